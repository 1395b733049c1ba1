# Four windmills on a ridge. A sail passes every three seconds.

effect windmills kind=air loop=24 loudness=-38
  noise volume=0>0.8@3>0.5@6>1@9>0.4@12>0@17 band=380>620@3>420@6>760@9>420@12 sharp=0.6 pan=-25   # gusts of wind
  noise volume=0>0.7@4>1@7>0.5@10>0.8@13>0@18 band=420>560@4>820@7>450@10>600@13 sharp=0.6 pan=25 at=11
  noise volume=0>0.7@3>0.3@6>1@9>0.2@12>0@16 band=2600>3400@9>2400@16 sharp=0.6 gain=-13 pan=-40   # long grass in the wind
  noise volume=0>0.6@4>1@7.5>0.3@11>0@16 band=3000>3900@7>2700@16 sharp=0.6 gain=-14 pan=40 at=11.5
  noise volume=0>0.9@0.7>0@1.7>0@3>1@3.7>0@4.7>0@6>0.8@6.7>0@7.7>0@9>1@9.7>0@10.7>0@12>0.9@12.7>0@13.7>0@15>1@15.7>0@16.7>0@18>0.8@18.7>0@19.7>0@21>1@21.7>0@22.7 band=300 sharp=0.9 gain=5 pan=-50   # the cloth of the sails
  tone  wave=saw pitch=98>110@0.5>92@0.9 vibrato=23 depth=0.05 volume=0>0.7@0.15>0.4@0.4>0.8@0.6>0@0.9 band=850 sharp=1.5 gain=-2 pan=-48 at=4.2   # an axle creaks now and then
  tone  wave=saw pitch=92>107@0.6>98@1 vibrato=19 depth=0.06 volume=0>0.5@0.2>0.3@0.5>0.8@0.7>0@1 band=780 sharp=1.5 gain=-2 pan=-48 at=13.3
  tone  wave=saw pitch=123>131@0.4>117@0.8 vibrato=27 depth=0.05 volume=0>0.7@0.2>0.3@0.4>0.6@0.6>0@0.8 band=1000 sharp=1.5 gain=-2 pan=50 at=19.1
  ring  times=4 pitch=220 partials=1,1.7,2.6 ring=0.13 gain=-8 pan=-42                             # a cogwheel that misses a tooth
